namespace VYRClient;

/// <summary>Layouts of the developer panel for each kind of build. SetupUI hides the panel, as this build is for players.</summary>
public partial class LoginDevUI
{
    public void SetupUI()
    {
        foreach (var button in _btnServers)
            button.SetActive(false);
        Show(_lblCurrentLoginServer, false);
        SetupUI_DaxorLive();
    }

    public void SetupUI_DaxorLive()
    {
        Show(_objDev, false);
        Show(_objTest, false);
        Show(_objDevToggle, false);
    }

    public void SetupUI_TaiwanStageMobile() => SetupStage("Taiwan Stage", "not use");
    public void SetupUI_DaxorStageMobile() => SetupStage("Daxor Stage", "Daxor Bot");
    public void SetupUI_DaxorDevMobile() => SetupStage("Daxor Dev", "Daxor Bot");

    public void SetupUI_ReleaseMobile()
    {
        ShowWholePanel();
        Offer(0, "Custom", isShown: null);
        Offer(1, "TX9 QA", isShown: true);
        Offer(2, "TX9 AWS", isShown: true);
        Offer(4, "TX9 Balance", isShown: true);
    }

    public void SetupUI_Dev()
    {
        ShowWholePanel();
        Offer(0, "Local", isShown: true);
        Offer(1, "TX9 Internal", isShown: true);
        Offer(2, "Daxor Bot", isShown: true);
        Offer(3, "TX9 QA", isShown: true);
        Offer(4, "TX9 Balance", isShown: true);
    }

    void SetupStage(string server, string other)
    {
        Show(_objDev, true);
        Show(_objDevToggle, true);
        Show(_objTest, false);
        Offer(0, "Custom", isShown: null);
        Offer(1, server, isShown: true);
        Offer(2, other, isShown: false);
    }

    void ShowWholePanel()
    {
        Show(_objDevUI, true);
        Show(_objDevToggle, true);
        Show(_objTest, true);
    }

    /// <param name="isShown">null leaves the button as it is</param>
    void Offer(int index, string caption, bool? isShown)
    {
        _lblServers[index].Text = caption;
        if (isShown is { } shown)
            _btnServers[index].SetActive(shown);
    }
}
