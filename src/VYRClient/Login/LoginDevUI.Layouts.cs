/*
 * Chooses which developer controls of the login scene are visible and which captions the server
 * buttons carry. Init calls SetupUI, which hides the controls, and the other layouts then show a
 * selection again. They address a server by its index in both _lblServers and _btnServers, so the
 * two lists must have the same order, and the largest layouts need five entries in each.
 */
namespace VYRClient;

// Layouts of the developer panel for each kind of build.
public partial class LoginDevUI
{
    public void SetupUI()
    {
        // Expects no null entry in the list, unlike Show, which skips a missing object.
        foreach (var button in _btnServers)
            button.SetActive(false);
        Show(_lblCurrentLoginServer, false);
        // Hides the developer controls, and the button that opens the panel.
        SetupUI_DaxorLive();
    }

    public void SetupUI_DaxorLive()
    {
        Show(_objDev, false);
        Show(_objTest, false);
        Show(_objDevToggle, false);
    }

    [PublicAPI] public void SetupUI_TaiwanStageMobile() => SetupStage("Taiwan Stage", "not use");
    [PublicAPI] public void SetupUI_DaxorStageMobile() => SetupStage("Daxor Stage", "Daxor Bot");
    [PublicAPI] public void SetupUI_DaxorDevMobile() => SetupStage("Daxor Dev", "Daxor Bot");

    [PublicAPI]
    public void SetupUI_ReleaseMobile()
    {
        ShowWholePanel();
        _lblServers[0].Text = "Custom";
        SetServerButton(1, "TX9 QA", isShown: true);
        SetServerButton(2, "TX9 AWS", isShown: true);
        // Skips button 3, which this layout does not use.
        SetServerButton(4, "TX9 Balance", isShown: true);
    }

    [PublicAPI]
    public void SetupUI_Dev()
    {
        ShowWholePanel();
        SetServerButton(0, "Local", isShown: true);
        SetServerButton(1, "TX9 Internal", isShown: true);
        SetServerButton(2, "Daxor Bot", isShown: true);
        SetServerButton(3, "TX9 QA", isShown: true);
        SetServerButton(4, "TX9 Balance", isShown: true);
    }

    /// <summary>
    /// Leaves _objDevUI as it is, so OnBtnDevUIOff or DevModeOn decides whether the panel itself is
    /// open.
    /// </summary>
    void SetupStage(string server, string other)
    {
        Show(_objDev, true);
        Show(_objDevToggle, true);
        Show(_objTest, false);
        // Sets only the caption. Button 0 stays hidden after SetupUI until DevModeOn shows it.
        _lblServers[0].Text = "Custom";
        SetServerButton(1, server, isShown: true);
        SetServerButton(2, other, isShown: false); // has a caption, but is not in use
    }

    void ShowWholePanel()
    {
        Show(_objDevUI, true);
        Show(_objDevToggle, true);
        Show(_objTest, true);
    }

    void SetServerButton(int index, string caption, bool isShown)
    {
        _lblServers[index].Text = caption;
        _btnServers[index].SetActive(isShown);
    }
}
