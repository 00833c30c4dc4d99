namespace VYRShareLib;

/// <summary>The member is looked up or computed while the game runs: no JSON source fills it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class JsonIgnoreAttribute : Attribute;
