using Engine;

namespace Showcase;

/// <summary>Collects the names of the templates that were visible on the screen, except in the galleries.</summary>
public sealed class ShownTemplates : IDisposable
{
    readonly List<(string Name, SceneObject Instance)> _awaited = [];

    public SortedSet<string> Names { get; } = [];

    public ShownTemplates() => Template.Made += Await;

    public void Look()
    {
        if (Scenes.Active.Name is GalleryScene.Name or PopupScene.Name)
            return;
        foreach (var (name, instance) in _awaited)
        {
            if (instance != null && !Names.Contains(name) && IsDrawn(instance.Transform))
                Names.Add(name);
        }
        _awaited.RemoveAll(made => made.Instance == null || Names.Contains(made.Name));
    }

    public void Dispose() => Template.Made -= Await;

    void Await(Template template, SceneObject instance) => _awaited.Add((template.Name, instance));

    static bool IsDrawn(Transform at) =>
        at.Object.ActiveInHierarchy && (at.GetComponent<Widget>() is { IsVisible: true } || at.GetComponent<Renderer>() != null || at.Children.Any(IsDrawn));
}
