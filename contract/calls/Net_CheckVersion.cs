namespace Gildbrook.Contract.Calls;

public sealed class Net_CheckVersion() : NetEvent(false, Enum_NetMessageType.check_version, "/auth/version")
{
    public string locale = "";
}

public sealed class Net_CheckVersion_Result : Net_ResultBase
{
    public Data data = new();

    public sealed class Data
    {
        /// <summary>The newest version there is, compared with the request's.</summary>
        public int version;

        /// <summary>Above 0: the game cannot go on without the update.</summary>
        public int force_update;
        public string title = "";
        public string message = "";
        public string link = "";
        public int lang_en_ver;
        public int bundle_ver;
        public int bundle_ver_intergrated;
    }
}
