namespace VYRShareLib;

/// <summary>The member is looked up or computed while the game runs: no packed form carries it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MessagePackIgnoreAttribute : Attribute;
