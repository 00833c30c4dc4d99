// Editors recognise the attribute by this namespace and name, and then do not report the method as unused.
namespace JetBrains.Annotations;

/// <summary>Marks a public method that the game itself never runs. Servers, scripts and tools may rely on it.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PublicAPIAttribute : Attribute;
