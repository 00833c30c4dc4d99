namespace Engine;

/// <summary>Work in steps of equal length, for a component beside a <see cref="RigidBody"/>.</summary>
public interface IFixedStep
{
    void FixedStep();
}
