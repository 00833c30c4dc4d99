namespace Engine;

/// <summary>A part in a cutscene, named as its object. The clips on that object work on the actor.</summary>
public sealed class CutsceneGroup : Component
{
    public SceneObject? actor;
}
