namespace Gildbrook.Contract.Rules;

/// <summary>Moves given or taken after 1 to 10 equal results in a row.</summary>
public sealed class DynamicBalancingData
{
    public int stage;
    public List<int> count_list = [];
}
