namespace Engine;

/// <summary>A plain class that templates may write as the value of a component's member.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TemplateDataAttribute : Attribute;
