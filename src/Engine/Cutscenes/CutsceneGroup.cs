namespace Engine;

/// <summary>A role in a cutscene, named after its object. The clips on that object and below it control the actor.</summary>
public sealed class CutsceneGroup : Component
{
    public SceneObject? actor;
}
