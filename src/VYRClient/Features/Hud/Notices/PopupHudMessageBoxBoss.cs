namespace VYRClient;

/// <summary>Tells of a boss or of a manor, each time in a box of its own.</summary>
public class PopupHudMessageBoxBoss : PassingNotice
{
    const float ManorSeconds = 5, ManorWait = 2;

    bool _isOfManorBattle;

    public override bool IsOutdated => _isOfManorBattle && !ManorManager.instance.IsBattleEnterTimeCurrentZone();

    public static PopupHudMessageBoxBoss? Show(PopupHudMessageBoxBoss_Notice notice)
    {
        var (title, text) = notice.words?.Invoke() ?? (notice.title, notice.msg);
        return Show(title, text, notice.time);
    }

    public static PopupHudMessageBoxBoss? Show(string? title, string? message, float time)
    {
        var box = UIManager.Instance.CreateUI<PopupHudMessageBoxBoss>();
        if (box == null)
            return null;
        box.SetBox(title, message);
        box.Show(time);
        return box;
    }

    /// <summary>Waits until the message before it has had its time.</summary>
    public static void ShowManorMessege(string? title, string? message) => ShowManorMessege(() => (title, message));

    /// <param name="words">title and message, asked for when it shows</param>
    public static void ShowManorMessege(Func<(string? Title, string? Message)> words)
    {
        var box = UIManager.Instance.CreateUI<PopupHudMessageBoxBoss>();
        if (box == null)
            return;
        box.Write(() =>
        {
            var (title, message) = words();
            box.SetBox(title, message);
        });
        box._isOfManorBattle = true;
        UIManager.AddStackableUI(box, ManorSeconds, ManorWait);
    }

    public void SetBox(string? title, string? message)
    {
        SetLabel("lbl_title", title);
        SetLabel("la_msg", message);
    }
}
