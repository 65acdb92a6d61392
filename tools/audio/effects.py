"""Every effect of the game: the files named here register theirs when they are read."""

import clan_effects  # noqa: F401
import interface_effects  # noqa: F401
import object_effects  # noqa: F401
import work_effects  # noqa: F401
from registry import EFFECTS  # noqa: F401
