# The folders of engine/, lowest floor first. A folder includes what stands below it; neighbours in a row don't know
# each other. A new folder needs a place here, a new file none.
set(floors
    "base time"
    "async signals fields data"
    "container net audio"
    "scene"
    "render physics"
    "assets platform"
    "ui"
    "animation tween"
    "app")
