/*
 * Steps through a table of popups, each a name with the action that opens it. Keys move through
 * the table by index, while the "popup" command looks an entry up by name; both end in Show, which
 * deletes the listed UIs before it opens the next. The UI manager is initialized in OnStart,
 * before the first popup.
 */
using Engine;
using VYRClient;
using static VYRClient.PopUpMessageBox;

namespace Game.Demo;

/// <summary>Shows one popup at a time with something in it. Whoever makes a popup adds a line here.</summary>
public sealed class PopupSamples : Component, IEachFrame
{
    /// <summary>
    /// The order here is the paging order. The actions fetch their texts when they run, not when
    /// the table is made, so a popup shown again appears in the current language.
    /// </summary>
    static readonly (string Name, Action Show)[] Samples =
    [
        ("message", static () => PopUpMessageBox.Show(Text("UIConfirm"), Text("Sample_Message"), ePopupType.Ok)),
        ("question", static () => PopUpMessageBox.Show(Text("Sample_Title"), Text("Sample_Question"), ePopupType.OkCancel, gold: 25000)),
        ("countdown", static () => ShowExitZoneTimer(Text("UIConfirm"), Text("Sample_Leave"), static (_, _) => { })),
        ("progress", static () => LockProgressScreen.ShowProgressScreen(true)),
        ("badge", ShowBadges),
        ("window", static () => UIManager.Instance.ShowUI("gallery/WindowSample")),
    ];

    /// <summary>
    /// Index of the sample shown last, -1 until the first Show.
    /// </summary>
    int _at = -1;

    public static void AddCommands() => RunCommands.Add("popup", static step =>
    {
        var at = Array.FindIndex(Samples, sample => sample.Name == step.Word(0, "the popup"));
        if (at < 0) throw step.Wrong("there is no such popup");
        return () =>
        {
            // Needs a PopupSamples in a scene by the time the step runs.
            Scenes.Find<PopupSamples>()!.Show(at);
            return true;
        };
    });

    protected override void OnStart()
    {
        UIManager.Instance.InitUI();
        Show(0);
    }

    void IEachFrame.EachFrame()
    {
        if (Input.WentDown(Key.PageDown)) Show((_at + 1) % Samples.Length);
        // Wraps round backwards: from 0 it gives (0 + 6 - 1) % 6 = 5, the last sample.
        if (Input.WentDown(Key.PageUp)) Show((_at + Samples.Length - 1) % Samples.Length);
        if (Input.WentDown(Key.Escape)) UIManager.Instance.OnBtnBack();
        // What follows runs only on Tab, so handling for another key belongs above this line.
        if (!Input.WentDown(Key.Tab)) return;
        Localization.Language = Localization.Language == "English" ? "한국어" : "English";
        // An open popup keeps the texts it was given, so it is opened anew in the other language.
        Show(_at);
    }

    void Show(int at)
    {
        foreach (var ui in UIManager.Instance.GetUIList()) UIManager.Instance.DeleteUI(ui.ID);
        _at = at;
        Samples[at].Show();
    }

    static string Text(string key) => Localization.Get(key)!;

    /// <summary>
    /// A method rather than a line in the table, because the badge and the disabled button are set
    /// on the box after it is made, and Show may return none.
    /// </summary>
    static void ShowBadges()
    {
        var box = PopUpMessageBox.Show(Text("Sample_Title"), Text("Sample_Message"), ePopupType.OkCancel);
        if (box == null) return;
        box.ShowBadge("btn_ok2", true, "3");
        box.SetButtonEnable("btn_cancel2", false);
    }
}
