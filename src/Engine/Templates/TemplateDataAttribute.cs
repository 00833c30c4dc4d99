namespace Engine;

/// <summary>Marks a plain class that templates may write as the value of a component's member.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TemplateDataAttribute : Attribute;
