namespace Gildbrook.Contract.Calls;

/// <summary>Fields that most replies begin with.</summary>
public class Net_ResultBase
{
    /// <summary>True when the server has carried out the request.</summary>
    public bool result;

    /// <summary>Index of the request that this reply belongs to.</summary>
    public int messageIdx;
    public int error;
}
