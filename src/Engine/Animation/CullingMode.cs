namespace Engine;

public enum CullingMode
{
    Always,
    /// <summary>States run on while nobody sees the figure; its nodes stand still.</summary>
    CullTransforms,
    CullCompletely,
}
