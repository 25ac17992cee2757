namespace Gildbrook.Contract.Rules;

/// <summary>Moves added or removed after 1 to 10 wins or losses in a row.</summary>
public sealed class DynamicBalancingData
{
    public int stage;
    public List<int> count_list = [];
}
