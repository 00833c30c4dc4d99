namespace Engine;

/// <summary>A copy of a controller in which single clips can be replaced, by the names that its states use.</summary>
public sealed class OverrideController(AnimatorController source) : AnimatorController(source.Name, source.Parameters, source.States, source.FromAny, new(source.Clips))
{
    public void Replace(string placeholder, AnimationClip clip) => Clips[placeholder] = clip;
}
