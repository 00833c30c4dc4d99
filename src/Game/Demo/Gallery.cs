/*
 * Builds a gallery page from its XML template and replaces it on a page key, on a command or when
 * the screen changes its size. OnWake loads theme, pictures, fragments and texts before it shows
 * the first page, so that they are there when the template is instantiated. Paths start at the
 * content folder, which is found by climbing up from the program's folder.
 */
using Engine;

namespace Game.Demo;

/// <summary>Shows one page of the gallery at a time, read from the content's sources so that an edit shows at the next look.</summary>
public sealed class Gallery : Component, IEachFrame
{
    static readonly string[] Pages = ["widgets", "text"];

    /// <summary>
    /// Runs when the component is constructed, so a missing content folder throws before OnWake.
    /// </summary>
    readonly string _content = FindContent();
    int _page;
    SceneObject? _shown;

    public static void AddCommands()
    {
        RunCommands.Add("gallery", static step =>
        {
            // Looked up before the function is returned, so a wrong page name fails before
            // anything is shown.
            var page = Array.IndexOf(Pages, step.Word(0, "the page"));
            if (page < 0) throw step.Wrong("there is no such page");
            return () =>
            {
                Scenes.FindObject("WindowPanel")!.GetComponent<Gallery>()!.Show(page);
                return true;
            };
        });
        RunCommands.Add("language", static step =>
        {
            var language = step.Word(0, "the language");
            return () =>
            {
                Localization.Language = language;
                return true;
            };
        });
    }

    protected override void OnWake()
    {
        UISkin.Theme = Theme.Load(Path.Combine(_content, "theme.xml"));
        // Unlike the texts and templates, the pictures come from the build's output beside the
        // content folder, so they must have been built.
        UISkin.AddFolder(Path.Combine(_content, "..", "artifacts", "content", "pictures", "atlas"));
        foreach (var file in (string[])["ui/fragments.xml", "ui/gallery/pieces.xml"])
            FragmentElement.AddAll(file, File.ReadAllText(Path.Combine(_content, file)));
        Localization.Load(File.ReadAllText(Path.Combine(_content, "ui", "gallery", "texts.csv")), true);
        Screen.Resized += ShowAgain;
        Show(0);
    }

    /// <summary>
    /// Without this, a resize would still call the destroyed gallery.
    /// </summary>
    protected override void OnDestroyed() => Screen.Resized -= ShowAgain;

    void IEachFrame.EachFrame()
    {
        if (Input.WentDown(Key.PageDown)) Show((_page + 1) % Pages.Length);
        // Adding the length before subtracting 1 keeps the remainder from going negative: from
        // page 0 it gives (0 + 2 - 1) % 2 = 1.
        if (Input.WentDown(Key.PageUp)) Show((_page + Pages.Length - 1) % Pages.Length);
        if (Input.WentDown(Key.Tab)) Localization.Language = Localization.Language == "English" ? "한국어" : "English";
    }

    public void Show(int page)
    {
        _page = page;
        if (_shown != null) EngineObject.DestroyNow(_shown);
        var file = Path.Combine(_content, "ui", "gallery", Pages[page]);
        // An aspect of 1.33 takes the page's _tablet file if there is one; otherwise the ordinary
        // file is used.
        var isTablet = Screen.Aspect is >= 1.3f and <= 1.44f && File.Exists(file + "_tablet.xml");
        _shown = new Template(Pages[page], File.ReadAllText(file + (isTablet ? "_tablet.xml" : ".xml"))).Instantiate(Object);
        // The template's root must have a Widget, which is stretched over the gallery's own
        // object.
        _shown.GetComponent<Widget>()!.AnchorTo(Object);
    }

    /// <summary>
    /// Rebuilds the same page, because the new aspect may call for the other file.
    /// </summary>
    void ShowAgain() => Show(_page);

    static string FindContent()
    {
        // GetDirectoryName returns null above the root, which ends the climb.
        for (var at = AppContext.BaseDirectory; at is not null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, "content", "theme.xml"))) return Path.Combine(at, "content");
        }
        throw new DirectoryNotFoundException("The gallery shows the sources of the content: run it from the repository");
    }
}
