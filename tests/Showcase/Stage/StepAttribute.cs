namespace Showcase;

/// <summary>Makes a method of the <see cref="Stage"/> a step of scripted runs. The words after the step's name are its arguments.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StepAttribute(string name) : Attribute
{
    public string Name => name;
}
