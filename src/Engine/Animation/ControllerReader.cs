using System.Globalization;

namespace Engine;

/// <summary>
/// Reads a controller: "float", "int", "bool" and "trigger" declare parameters; "state" holds its clip or, with
/// "blend" (and "ease"), several "motion"s, its "behaviour"s and its transitions ("to"); "any" is a transition from every state.
/// A condition is a parameter's name, "!name", or "name &gt; 0.5" (also &lt; and =), several joined by commas.
/// A clip "battle|wait" is the first of these that exists, and the controller stores it as "battle". The short name of a state "thrown.dead" is "dead".
/// </summary>
sealed class ControllerReader(Func<string, AnimationClip?> findClip)
{
    readonly List<AnimatorParameter> _parameters = [];
    readonly List<TemplateNode> _states = [];
    readonly Dictionary<string, AnimationClip> _clips = [];

    public AnimatorController Read(TemplateNode root)
    {
        var any = new List<TemplateNode>();
        foreach (var node in root.Children)
        {
            switch (node.Element)
            {
                case "float": AddParameter(node, ParameterKind.Float); break;
                case "int": AddParameter(node, ParameterKind.Int); break;
                case "bool": AddParameter(node, ParameterKind.Bool); break;
                case "trigger": AddParameter(node, ParameterKind.Trigger); break;
                case "state": _states.Add(node); break;
                case "any": any.Add(node); break;
                default: throw node.Error($"a controller has no {node.Element}");
            }
        }
        if (_states.Count == 0)
            throw root.Error("a controller needs a state");
        return new AnimatorController(root.Template, [.. _parameters], [.. _states.Select(ReadState)], [.. any.Select(ReadTransition)], _clips);
    }

    void AddParameter(TemplateNode node, ParameterKind kind)
    {
        foreach (var name in Need(node, "name").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            _parameters.Add(new AnimatorParameter(name, Animator.HashOf(name), kind, node.Number("value", 0)));
    }

    AnimatorState ReadState(TemplateNode node)
    {
        var name = Need(node, "name");
        var motions = node.Children.Where(c => c.Element == "motion").Select(c => new Motion(AddClip(c, Need(c, "clip")), c.Number("at", 0))).ToArray();
        if (motions.Length == 0)
            motions = [new Motion(AddClip(node, node.Get("clip") ?? name), At: 0)];
        return new AnimatorState
        {
            Name = name,
            Index = _states.IndexOf(node),
            Hash = Animator.HashOf(name),
            ShortHash = Animator.HashOf(name[(name.LastIndexOf('.') + 1)..]),
            Motions = motions,
            BlendBy = node.Get("blend") is { } blend ? IndexOfParameter(node, blend) : -1,
            SpeedBy = node.Get("speedBy") is { } speedBy ? IndexOfParameter(node, speedBy) : -1,
            Speed = node.Number("speed", 1),
            // Only a blend can be eased.
            Ease = node.Get("blend") is null ? 0 : node.Number("ease", 0),
            Loops = node.Get("loop") == "1",
            Transitions = [.. node.Children.Where(c => c.Element == "to").Select(ReadTransition)],
            Behaviours = [.. node.Children.Where(c => c.Element == "behaviour")],
        };
    }

    Transition ReadTransition(TemplateNode node)
    {
        var to = Need(node, "state");
        var index = _states.FindIndex(s => s.Get("name") == to);
        if (index < 0)
            throw node.Error($"there is no state {to}");
        return new Transition
        {
            To = index,
            Conditions = node.Get("if") is { } conditions ? [.. conditions.Split(',').Select(c => ReadCondition(node, c.Trim()))] : [],
            Fade = node.Number("fade", 0.15f),
            After = node.Number("after", -1),
            ToSelf = node.Get("self") != "0",
        };
    }

    Condition ReadCondition(TemplateNode node, string text)
    {
        if (text.StartsWith('!'))
            return new Condition(IndexOfParameter(node, text[1..]), '!', Value: 0);
        var at = text.AsSpan().IndexOfAny("<>=");
        if (at < 0)
            return new Condition(IndexOfParameter(node, text), '?', Value: 0);
        if (!float.TryParse(text.AsSpan(at + 1), NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
            throw node.Error($"\"{text}\" does not compare with a number");
        return new Condition(IndexOfParameter(node, text[..at].Trim()), text[at], value);
    }

    int IndexOfParameter(TemplateNode node, string name)
    {
        var index = _parameters.FindIndex(p => p.Name == name);
        return index >= 0 ? index : throw node.Error($"there is no parameter {name}");
    }

    /// <summary>Adds the first of the clips that exists, always under the first name, and returns that name.</summary>
    string AddClip(TemplateNode node, string choices)
    {
        var names = choices.Split('|');
        var name = names[0];
        if (_clips.ContainsKey(name))
            return name;
        var clip = names.Select(findClip).FirstOrDefault(found => found != null);
        if (clip == null)
            throw node.Error($"there is no clip {choices}");
        _clips[name] = clip;
        return name;
    }

    static string Need(TemplateNode node, string attribute) => node.Get(attribute) ?? throw node.Error($"{node.Element} needs {attribute}");
}
