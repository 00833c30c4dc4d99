namespace VYRShareLib;

/// <summary>Excludes a member from binary formats, because it is looked up or computed while the game runs.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MessagePackIgnoreAttribute : Attribute;
