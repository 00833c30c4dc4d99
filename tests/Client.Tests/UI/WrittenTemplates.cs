using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Templates that a test writes itself.</summary>
public sealed class WrittenTemplates : IAssetSource
{
    readonly Dictionary<string, Template> _templates = new(StringComparer.OrdinalIgnoreCase);

    public string this[string path]
    {
        set
        {
            _templates["ui/" + path] = new Template(path, value);
            // An earlier text of the path may be in use.
            if (ResourceManager.IsInstall)
                ResourceManager.Instance.ClearResource();
        }
    }

    public T? Load<T>(string path) where T : Asset => _templates.GetValueOrDefault(path) as T;

    public void Clear() => _templates.Clear();
}
