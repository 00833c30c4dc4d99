namespace VYRShareLib;

/// <summary>Marks a member that holds keys of texts that players see. The content builder reports keys that lack a text in a language.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;
