namespace Engine;

/// <summary>Work before each step of the <see cref="RigidBody"/> on the same object, every <see cref="RigidBody.StepSeconds"/>.</summary>
public interface IFixedStep
{
    void FixedStep();
}
