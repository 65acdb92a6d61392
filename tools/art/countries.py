"""The countries beyond the valley. Each has its own ground, rock and growth; people, resources and signs stay.

A picture made `everywhere` exists once for each country and is called after it: Grass, GrassCoast, GrassSnow, GrassFire ...
"""

COUNTRIES = {
    "Coast": {"grass": "sand", "pine": "leaf", "track": "dune", "heath": "sand"},
    "Snow": {"grass": "snow", "earth": "frost", "track": "frost", "leaf": "snow", "cliff": "slate", "heath": "frost"},
    "Fire": {"grass": "ash", "earth": "cinder", "track": "cinder", "leaf": "plum", "pine": "rust", "cliff": "slate",
             "water": "lava", "heath": "ash"},
    "Jungle": {"grass": "moss", "earth": "loam", "track": "loam", "leaf": "pine", "pine": "teal", "cliff": "slate",
               "heath": "moss"},
    "Canyon": {"grass": "clay", "track": "chalk", "leaf": "heath", "pine": "leaf", "cliff": "rust", "heath": "clay"},
}


def everywhere(make, name, *args, instead=None, **how):
    """Makes a picture for the valley, and again for each other country.

    `instead` holds drawings that take the place of the repainted one: {"Snow": draw}.
    """
    make(name, *args, **how)
    for country, tones in COUNTRIES.items():
        own = (instead or {}).get(country)
        make(name + country, *(args[:-1] + (own,) if own else args), tint=None if own else tones, **how)
