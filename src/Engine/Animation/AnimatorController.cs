namespace Engine;

/// <summary>Animation states and the transitions between them. Many animators share one controller.</summary>
public class AnimatorController : Asset
{
    public override string Name { get; set; }
    public AnimatorParameter[] Parameters { get; }
    internal AnimatorState[] States { get; }
    internal Transition[] FromAny { get; }
    /// <summary>The clips by the names that the states use.</summary>
    internal Dictionary<string, AnimationClip> Clips { get; }

    internal AnimatorController(string name, AnimatorParameter[] parameters, AnimatorState[] states, Transition[] fromAny, Dictionary<string, AnimationClip> clips)
    {
        Name = name;
        Parameters = parameters;
        States = states;
        FromAny = fromAny;
        Clips = clips;
    }

    /// <summary>Reads a controller from its XML text; the clips are found by name.</summary>
    public static AnimatorController Read(string name, string text, Func<string, AnimationClip?> clips) =>
        new ControllerReader(clips).Read(TemplateNode.Parse(name, text));

    public static AnimatorController Read(TemplateNode root, Func<string, AnimationClip?> clips) => new ControllerReader(clips).Read(root);
}

/// <summary>A clip of a state, used alone where the blend parameter is <paramref name="At"/>.</summary>
readonly record struct Motion(string Clip, float At);

sealed class AnimatorState
{
    public required string Name;
    public required int Index, Hash, ShortHash;
    public required Motion[] Motions;
    public int BlendBy = -1, SpeedBy = -1;
    public float Speed = 1;
    /// <summary>Seconds that the blend takes to follow its parameter by 1; 0 for at once.</summary>
    public float Ease;
    public bool Loops;
    public Transition[] Transitions = [];
    public TemplateNode[] Behaviours = [];
}

/// <param name="Sign">'?' for true, '!' for false, or a comparison with the value</param>
readonly record struct Condition(int Parameter, char Sign, float Value);

sealed class Transition
{
    public required int To;
    public required Condition[] Conditions;
    public float Fade;
    /// <summary>The normalized time that the state must have reached; negative for any.</summary>
    public float After = -1;
    public bool ToSelf = true;
}
