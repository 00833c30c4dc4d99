using Engine;

namespace ClientTests;

/// <summary>Templates that a test writes itself.</summary>
public sealed class WrittenTemplates : IAssetSource
{
    readonly Dictionary<string, Template> _templates = [];

    public string this[string path] { set => _templates["ui/" + path] = new Template(path, value); }

    public T? Load<T>(string path) where T : Asset => _templates.GetValueOrDefault(path) as T;

    public void Clear() => _templates.Clear();
}
