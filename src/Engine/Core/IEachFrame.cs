namespace Engine;

/// <summary>Work in each frame. Lower orders run first; within one order, whoever was enabled first.</summary>
public interface IEachFrame
{
    int FrameOrder => 0;
    void EachFrame();
}
