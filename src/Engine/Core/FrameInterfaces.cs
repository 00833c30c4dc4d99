namespace Engine;

/// <summary>Work in each frame. Lower orders run first; within one order, whoever was enabled first.</summary>
public interface IEachFrame
{
    int FrameOrder => 0;
    void EachFrame();
}

/// <summary>Animation work: after the frame's game logic, before routines and late work.</summary>
public interface IAnimate
{
    void Animate(float seconds);
}

/// <summary>Work that needs everything else to have moved already: cameras, facing, trails, layout.</summary>
public interface ILateFrame
{
    int LateOrder => 0;
    void LateFrame();
}

/// <summary>Draws over everything with <see cref="Gui"/>.</summary>
public interface IGuiPass
{
    void DrawGui();
}
