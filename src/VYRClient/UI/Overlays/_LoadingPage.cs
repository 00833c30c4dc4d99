using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A loading screen with a picture, a tip and a progress bar. It works without <see cref="UIManager"/>.</summary>
public class _LoadingPage : Component
{
    const string LOADINGPAGE = "ui/Etc/LoadingPage", TipPrefix = "Tip";

    static _LoadingPage? _Instance;

    public Label? progressLabel;
    public ProgressBar? progressBar;
    public Label? tipLabel;
    readonly List<string> listTip = [];

    /// <summary>The loading screen, created on first use; null if there is no template.</summary>
    public static _LoadingPage? Instance
    {
        get
        {
            if (_Instance != null)
                return _Instance;
            var template = UIResources.Load<Template>(LOADINGPAGE);
            if (template == null)
                return null;
            var page = template.Instantiate();
            DontDestroyOnLoadManager.DontDestroyOnLoad(page);
            _Instance = page.GetInChildren<_LoadingPage>(inactiveToo: true);
            return _Instance;
        }
    }

    [PublicAPI]
    public void SetProgress(float progress)
    {
        if (progressLabel != null)
            progressLabel.Text = "Loading... " + MathF.Round(progress * 100).ToString(CultureInfo.InvariantCulture) + "%";
        if (progressBar != null)
            progressBar.Value = progress;
    }

    [PublicAPI] public void Show() => Object.SetActive(true);

    [PublicAPI]
    public void Hide()
    {
        Object.SetActive(false);
        // Hides all pictures. The next OnEnabled shows one of them at random.
        foreach (var picture in Object.AllInChildren<TextureWidget>(inactiveToo: true))
            picture.Enabled = false;
    }

    protected override void OnEnabled()
    {
        // Checks Object.Active, because ActiveInHierarchy is still false: children are activated after their parent.
        var pictures = Object.AllInChildren<TextureWidget>(inactiveToo: true).FindAll(static picture => picture.Object.Active);
        // Shows a random picture. The others are already disabled.
        if (pictures.Count > 0)
            pictures[ThreadSafeRandom.Instance.Next(pictures.Count)].Enabled = true;
        FindTips();
        if (listTip.Count > 0 && tipLabel != null)
            tipLabel.Text = Localization.Get(listTip[ThreadSafeRandom.Instance.Next(listTip.Count)])!;
    }

    void FindTips()
    {
        if (listTip.Count > 0)
            return;
        listTip.AddRange(Localization.Keys.Where(static key => key.StartsWith(TipPrefix, StringComparison.Ordinal)).Order(StringComparer.Ordinal));
    }
}
