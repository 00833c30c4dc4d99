namespace Engine;

/// <summary>An operation without arguments that a template may bind to a control.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OperationAttribute : Attribute;
