namespace VYRShareLib;

/// <summary>
/// Marks a member that holds ids of rows of another table, such as "ItemData.itemId". The content builder reports ids without a row.
/// 0 and negative ids mean that there is no row.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RefersToAttribute(string member) : Attribute
{
    public string Member { get; } = member;
}
