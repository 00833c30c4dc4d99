namespace VYRShareLib;

/// <summary>What the data editors tell about a member.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CommentAttribute(string comment) : Attribute
{
    public string comment { get; } = comment;
}
