namespace Engine;

/// <summary>Animation work: after the frame's game logic, before coroutines and late work.</summary>
public interface IAnimate
{
    void Animate(float seconds);
}
