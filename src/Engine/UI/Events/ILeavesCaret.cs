namespace Engine;

/// <summary>Interrupts whoever types: a press on it does not take the caret out of his line.</summary>
public interface ILeavesCaret
{
    bool LeavesCaret(SceneObject pressed);
}
