namespace VYRShareLib;

/// <summary>Explanation of a member in the data editors.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CommentAttribute(string comment) : Attribute
{
    public string comment { get; } = comment;
}
