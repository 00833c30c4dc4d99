namespace Engine;

/// <summary>A controller of which single clips are replaced, by the names that its states call them.</summary>
public sealed class OverrideController(AnimatorController source) : AnimatorController(source.Name, source.Parameters, source.States, source.FromAny, new(source.Clips))
{
    public void Replace(string placeholder, AnimationClip clip) => Clips[placeholder] = clip;
}
