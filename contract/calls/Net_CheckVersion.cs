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
        /// <summary>Newest version of the game, to be compared with the version of the request.</summary>
        public int version;

        /// <summary>Above 0 when the game can't continue without the update.</summary>
        public int force_update;
        public string title = "";
        public string message = "";
        public string link = "";
        public int lang_en_ver;
        public int bundle_ver;
        public int bundle_ver_intergrated;
    }
}
