namespace Gildbrook.Contract.Calls;

public sealed class Net_UserProfile() : NetEvent(false, Enum_NetMessageType.user_profile, "/user/set_profile")
{
    public string user_name = "";
    public int user_pic;
}

public sealed class Net_UserProfileResult : Net_ResultBase
{
    public UserProfieData data = new();
}

public sealed class UserProfieData
{
    public string input_word = "";

    /// <summary>The name in the form that other players see, without offensive words.</summary>
    public string clean_word = "";
    public int input_pic;
}
