"""The countries beyond the valley. Each has its own ground, rock and growth; people, resources and signs stay.

A picture made `everywhere` exists once for each country and is called after it: Grass, GrassCoast, GrassSnow, GrassFire ...
What the clan works on is drawn once; the content build repaints what is ground or growth on it.
"""

import json

from kit import ROOT

COUNTRIES = json.loads((ROOT / "bundles.json").read_text())["variants"]


def everywhere(make, name, *args, instead=None, **how):
    """Makes a picture for the valley, and again for each other country.

    `instead` holds drawings that take the place of the repainted one: {"Snow": draw}.
    """
    make(name, *args, **how)
    for country, tones in COUNTRIES.items():
        own = (instead or {}).get(country)
        make(name + country, *(args[:-1] + (own,) if own else args), tint=None if own else tones, **how)
