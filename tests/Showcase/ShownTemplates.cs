using Engine;

namespace Showcase;

/// <summary>Notes the templates of which the game has had something on the screen. What the galleries show does not count.</summary>
public sealed class ShownTemplates : IDisposable
{
    readonly List<(string Name, SceneObject Instance)> _awaited = [];

    public SortedSet<string> Names { get; } = [];

    public ShownTemplates() => Template.Made += Await;

    public void Look()
    {
        if (Scenes.Active.Name is GalleryScene.Name or PopupScene.Name)
            return;
        _awaited.RemoveAll(made => made.Instance == null || Names.Contains(made.Name) || (IsDrawn(made.Instance.Transform) && Names.Add(made.Name)));
    }

    public void Dispose() => Template.Made -= Await;

    void Await(Template template, SceneObject instance) => _awaited.Add((template.Name, instance));

    static bool IsDrawn(Transform at) =>
        at.Object.ActiveInHierarchy && (at.GetComponent<Widget>() is { IsVisible: true } || at.GetComponent<Renderer>() != null || at.Children.Any(IsDrawn));
}
