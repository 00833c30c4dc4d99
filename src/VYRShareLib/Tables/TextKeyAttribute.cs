namespace VYRShareLib;

/// <summary>The member holds keys of texts that players see. The content builder reports those without a text in some language.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextKeyAttribute : Attribute;
