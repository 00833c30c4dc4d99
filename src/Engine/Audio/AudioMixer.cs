namespace Engine;

/// <summary>Groups of sounds with a loudness each, in decibels.</summary>
public sealed class AudioMixer(string name, params string[] groups) : Asset
{
    readonly AudioGroup[] _groups = [.. groups.Select(g => new AudioGroup(g))];

    public override string Name { get; set; } = name;
    public IReadOnlyList<AudioGroup> Groups => _groups;

    public AudioGroup? Find(string group) => Array.Find(_groups, g => g.Name == group);

    public bool SetDecibels(string group, float decibels)
    {
        var found = Find(group);
        if (found is null) return false;
        found.Decibels = decibels;
        return true;
    }

    public bool TryGetDecibels(string group, out float decibels)
    {
        var found = Find(group);
        decibels = found?.Decibels ?? 0;
        return found is not null;
    }
}

public sealed class AudioGroup(string name)
{
    const float Silence = -80;

    public string Name { get; } = name;
    public float Decibels { get; set; }
    public float Gain => Decibels <= Silence ? 0 : MathF.Pow(10, Decibels / 20);
}
