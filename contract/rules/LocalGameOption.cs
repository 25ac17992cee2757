namespace Gildbrook.Contract.Rules;

public sealed class LocalGameOption
{
    public int server_version;
    public bool Option_BGM = true;
    public bool Option_SFX = true;
}
