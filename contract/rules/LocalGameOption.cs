namespace Gildbrook.Contract.Rules;

public sealed class LocalGameOption
{
    public int server_version;
    public bool Option_BGM;
    public bool Option_SFX;
}
