using Engine;

namespace Showcase;

/// <summary>Shows one page of the gallery at a time. Reads the content's sources, so that edits show without a build.</summary>
public sealed class Gallery : Component, IEachFrame
{
    static readonly string[] Pages = ["widgets", "text", "screen"];

    readonly string _content = LooseContent.Find()!;
    int _page;
    SceneObject? _shown;

    public static void AddCommands()
    {
        RunCommands.Add("gallery", static step =>
        {
            var page = Array.IndexOf(Pages, step.Word(0, "the page"));
            if (page < 0)
                throw step.Wrong("there is no such page");
            return () =>
            {
                Scenes.FindObject("WindowPanel")!.GetComponent<Gallery>()!.Show(page);
                return true;
            };
        });
    }

    protected override void OnWake()
    {
        UISkin.Theme = Theme.Load(Path.Combine(_content, "theme.xml"));
        UISkin.AddFolder(Path.Combine(_content, "..", "artifacts", "content", "pictures", "atlas"));
        FragmentElement.AddAll("pieces.xml", File.ReadAllText(FileOf("pieces.xml")));
        LooseContent.LoadTexts(_content);
        Localization.Load(File.ReadAllText(FileOf("texts.csv")), merge: true);
        Screen.Resized += ShowAgain;
        Show(0);
    }

    protected override void OnDestroyed() => Screen.Resized -= ShowAgain;

    void IEachFrame.EachFrame()
    {
        if (Input.WentDown(Key.PageDown))
            Show((_page + 1) % Pages.Length);
        if (Input.WentDown(Key.PageUp))
            Show((_page + Pages.Length - 1) % Pages.Length);
        if (Input.WentDown(Key.Tab))
            Localization.Language = Localization.Language == "English" ? "한국어" : "English";
    }

    public void Show(int page)
    {
        _page = page;
        if (_shown != null)
            EngineObject.DestroyNow(_shown);
        var file = FileOf(Pages[page]);
        var isTablet = Screen.Aspect is >= 1.3f and <= 1.44f && File.Exists(file + "_tablet.xml");
        _shown = new Template(Pages[page], File.ReadAllText(file + (isTablet ? "_tablet.xml" : ".xml"))).Instantiate(Object);
        _shown.GetComponent<Widget>()!.AnchorTo(Object);
    }

    void ShowAgain() => Show(_page);

    string FileOf(string name) => Path.Combine(LooseContent.Samples(_content), "ui", "gallery", name);
}
