using System.Collections;
using Engine;

namespace VYRClient;

// Shows texts and progress in the loading scene while the steps run.
public partial class LoadingManager
{
    const string FirstLanguage = "한국어";

    /// <summary>Name of the stored setting with the player's language.</summary>
    public const string LanguageSetting = "Language";

    static readonly string[] Dots = [".  ", ".. ", "..."];

    /// <summary>The progress text without the moving dots.</summary>
    string progressText = "";
    Coroutine? coUILoadingProgress;

    /// <summary>The panel that contains the whole loading screen. The scene loader fades it out.</summary>
    public Panel? loadingPanel;

    public Label? progressLabel;
    public Label? processLabel;
    public Label? tipLabel;
    public ProgressBar? progressBar;
    public Label? progressBarLabel;

    public void StartUI()
    {
        SetProgressText(step: Text(TextId.Starting));
        SetProcessText(detail: "");
        SetTipText("");
        SetProgressBar(0);
        SetLoadingProgress(showsDots: true);
    }

    public void EndUI()
    {
        SetProgressText(step: Text(TextId.Ready));
        SetProcessText(detail: "");
        SetProgressBar(1);
        SetLoadingProgress(showsDots: false);
    }

    /// <summary>Shows a text for the current loading step. CoDots adds the moving dots.</summary>
    public void SetProgressText(string? step)
    {
        if (string.IsNullOrEmpty(step))
            step = "Loading";
        if (step == progressText)
            return;
        progressText = step;
        ShowProgressText(dots: "");
    }

    /// <summary>Shows a detail of the current step, such as a file name.</summary>
    public void SetProcessText(string detail) => SetText(processLabel, detail);

    public void SetTipText(string text) => SetText(tipLabel, text);

    public void ShowProcessText(bool show)
    {
        if (processLabel != null)
            processLabel.Object.SetActive(show);
    }

    /// <summary>Starts or stops the moving dots. Only the first loading step can start them.</summary>
    public void SetLoadingProgress(bool showsDots)
    {
        // Detects the first loading step: StartLoadingProcess sets coLoadingProcess only after this step has begun.
        var isFirstStep = coLoadingProcess is null;
        if (!showsDots)
        {
            coUILoadingProgress?.Stop();
            coUILoadingProgress = null;
        }
        else if (isFirstStep)
        {
            coUILoadingProgress = StartCoroutine(CoDots());
        }
    }

    public void ChangeAllLabelFont_LoadingScene()
    {
        if (loadingPanel != null)
            ChangeFont(loadingPanel.Object);
    }

    public static void ChangeFont(SceneObject target) => UIManager.ChangeFont(target);

    /// <summary>Loads the texts that are needed until the bundles are open, and selects the stored language.</summary>
    public static void LoadFirstTexts()
    {
        // Skips loading if texts are already loaded. Otherwise, the texts from the bundles would be replaced.
        if (Localization.Has(Key(TextId.LoadingGameData)))
            return;
        var texts = Engine.Assets.Load<TextAsset>("Localization");
        if (texts == null)
            return;
        Localization.Load(texts.Text, merge: true);
        Localization.Language = StoredSettings.GetString(LanguageSetting, FirstLanguage);
    }

    void ResetScreen()
    {
        SetText(tipLabel, "");
        SetText(progressLabel, "");
        SetText(progressLabel_SkillPreview, "");
        ShowSkillPreviewProgressBar(false);
        ShowSkillPreviewButton(false);
        if (msgBox != null)
            msgBox.CloseMessageBox();
        SetLoadingProgress(showsDots: false);
        ShowNextTipButton(false);
        ShowPrevTipButton(false);
        ShowCaption("", "");
    }

    IEnumerator CoDots()
    {
        for (var count = 0; ; count = (count + 1) % Dots.Length)
        {
            ShowProgressText(Dots[count]);
            yield return Waiters.Seconds(1);
        }
    }

    void ShowProgressText(string dots)
    {
        SetText(progressLabel, progressText + dots);
        SetText(progressLabel_SkillPreview, progressText + dots);
    }

    static void SetText(Label? label, string text)
    {
        if (label != null && label.Text != text)
            label.Text = text;
    }
}
