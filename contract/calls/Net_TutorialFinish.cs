using Gildbrook.Contract.Player;

namespace Gildbrook.Contract.Calls;

public sealed class Net_TutorialFinish() : NetEvent(true, Enum_NetMessageType.tutorial_state_update, "/logs/set_tutorial")
{
    public Enum_TutorialCode tutorial_index;
}

public sealed class Net_IngameTutorialFinish()
    : NetEvent(true, Enum_NetMessageType.tutorial_state_update, "/logs/set_tutorial_ingame")
{
    public Enum_Ingame_TutorialCode tutorial_index;
}
