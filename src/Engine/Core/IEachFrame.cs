namespace Engine;

/// <summary>Work in each frame. Lower orders run first; within one order, the component that was enabled first.</summary>
public interface IEachFrame
{
    int FrameOrder => 0;
    void EachFrame();
}
