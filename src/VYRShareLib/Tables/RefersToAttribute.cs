namespace VYRShareLib;

/// <summary>
/// The member holds ids of rows of another table, such as "ItemData.itemId". The content builder refuses an id without a row;
/// 0 and below stand for none.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RefersToAttribute(string member) : Attribute
{
    public string Member { get; } = member;
}
