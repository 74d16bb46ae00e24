Flyouts { shown: ticks }
