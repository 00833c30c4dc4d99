namespace Engine;

public enum CullingMode
{
    Always,
    /// <summary>While no camera sees the figure, its states run on, but its nodes do not move.</summary>
    CullTransforms,
    CullCompletely,
}
