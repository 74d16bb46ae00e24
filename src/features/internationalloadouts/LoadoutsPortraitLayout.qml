import Quorvel.Features.Internationalloadouts

LoadoutsWizard {}
