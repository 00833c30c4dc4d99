namespace VYRShareLib;

/// <summary>Excludes a member from JSON sources, because it is looked up or computed while the game runs.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class JsonIgnoreAttribute : Attribute;
