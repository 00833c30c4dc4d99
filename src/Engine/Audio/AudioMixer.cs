namespace Engine;

/// <summary>Groups of sounds, each with its volume in decibels.</summary>
public sealed class AudioMixer(string name, params string[] groups) : Asset
{
    readonly AudioGroup[] _groups = [.. groups.Select(g => new AudioGroup(g))];

    public override string Name { get; set; } = name;
    public IReadOnlyList<AudioGroup> Groups => _groups;

    public AudioGroup? Find(string group) => Array.Find(_groups, g => g.Name == group);
}
