Flyouts { shown: search }
