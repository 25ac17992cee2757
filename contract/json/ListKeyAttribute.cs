namespace Gildbrook.Contract.Json;

/// <summary>
/// Marks the field that identifies a record within its list. When a list is read, records without this field are left
/// out, and so are records that repeat the value of an earlier one.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ListKeyAttribute : Attribute;
