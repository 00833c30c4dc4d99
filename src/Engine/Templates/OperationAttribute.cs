namespace Engine;

/// <summary>Marks a method without parameters that templates may bind to a control.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OperationAttribute : Attribute;
