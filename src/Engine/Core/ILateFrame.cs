namespace Engine;

/// <summary>Work that needs everything else to have moved already: cameras, facing, trails, layout.</summary>
public interface ILateFrame
{
    int LateOrder => 0;
    void LateFrame();
}
