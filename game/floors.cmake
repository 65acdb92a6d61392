# The folders of game/, lowest floor first. A folder includes what stands below it; neighbours in a row don't know
# each other. A new folder needs a place here, a new file none.
set(floors
    "shared"
    "records"
    "persistence"
    "core"
    "windows"
    "economy"
    "level"
    "workers mapobjects rules"
    "hud effects"
    "rewards"
    "shop analytics"
    "levelwindows tutorials"
    "menu"
    "start devtools")
