namespace Gildbrook.Contract.Json;

/// <summary>
/// Marks the field that tells a record from the others of its list. Reading a list leaves out every record whose key is missing or
/// has been there before.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ListKeyAttribute : Attribute;
