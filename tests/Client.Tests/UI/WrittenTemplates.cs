using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Templates that a test writes itself.</summary>
public sealed class WrittenTemplates : IAssetSource
{
    readonly Dictionary<string, Template> _templates = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Template of a window, by its path below <c>ui/</c>.</summary>
    public string this[string path] { set => Put("ui/" + path, value); }

    public void Put(string path, string text)
    {
        _templates[path] = new Template(path, text);
        // Clears the cache, which may hold an earlier template of this path.
        if (ResourceManager.IsInstall)
            ResourceManager.Instance.ClearResource();
    }

    public T? Load<T>(string path) where T : Asset => _templates.GetValueOrDefault(path) as T;

    public void Clear() => _templates.Clear();
}
