using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Announces what a fountain has given to a player.</summary>
public class PopupFountainMessage : UIPopup3
{
    const float ShowSeconds = 2;

    /// <summary>Key of the label with the last words of most messages.</summary>
    const string SentenceEnd = "lbl_label3";

    const string BuffLine = "lbl_label4";

    static readonly string[] Lines = ["lbl_label1", "lbl_label2", "lbl_label2_1", BuffLine];

    public static PopupFountainMessage? ShowUI(PopupFountainMessage_Notice notice) =>
        ShowUI(notice.name, notice.gold, notice.itemId, notice.buff, notice.dia, notice.type);

    public static PopupFountainMessage? ShowUI(string? name, long gold, int itemId, int buff, long dia, eFountainType type)
    {
        if (UIManager.Open<PopupFountainMessage>() is not { } popup)
            return null;
        popup.Clear();
        popup.ShowName(name, type);
        // Each reward hides the one before it, so the order decides which one is visible.
        popup.ShowGetGold(gold);
        popup.ShowGetDia(dia);
        popup.ShowGetItem(itemId);
        popup.ShowBuff(buff, type);
        // Stops the timer of the previous message, because it would close this message too early.
        popup.StopAutoClose();
        popup.StartAutoClose(ShowSeconds);
        if (ZonePlayer.IsInstall && name == ZonePlayer.Instance.PCName)
            popup.ShowEffectByType(gold, itemId, dia, type);
        return popup;
    }

    protected override void OnInit() => IsCanBackBtn = false;

    void Clear()
    {
        foreach (var key in Lines)
            SetLabel(key, "");
        SetVisible(SentenceEnd, false);
    }

    void ShowName(string? name, eFountainType type)
    {
        if (!string.IsNullOrEmpty(name))
            SetLabel("lbl_label1", Localization.Format(type == eFountainType.Gold ? "FOUNTAIN_GOLD_REWARD1" : "DIA_FOUNTAIN_REWARD1", name));
    }

    void ShowGetGold(long gold) => ShowAmount(gold, "UITreviMsgGold", "#FFDD00FF");

    void ShowGetDia(long dia) => ShowAmount(dia, "UITreviMsgDia", "#18D9FFFF");

    void ShowAmount(long amount, string textKey, string color)
    {
        if (amount == 0)
            return;
        ShowLine("lbl_label2", Localization.Format(textKey, amount.ToStringCurrency()));
        SetLabelColor("lbl_label2", UIAssist.HexToColor(color));
    }

    void ShowGetItem(int itemId)
    {
        if (itemId == 0 || DataManager.Instance.GetItemData(itemId) is not { } row)
            return;
        ShowLine("lbl_label2_1", ItemUtil.GetItemName(itemId));
        // Outline the item's name in a dark shade of its grade's colour.
        if (ItemUtil.GetItemGradeColorToHex((eItemGrade)row.itemRank, includeBorder: false) is { Length: > 0 } hex)
            SetLabelColor_Ouline("lbl_label2_1", Color.Lerp(UIAssist.HexToColor(hex), Color.Black, 0.75f));
    }

    void ShowBuff(int eventId, eFountainType type)
    {
        if (eventId != 0 && DataManager.Instance.GetServerEventData(eventId) is not null)
            ShowLine(BuffLine, Localization.Get(type == eFountainType.Gold ? "FOUNTAIN_GOLD_BUFF" : "DIA_FOUNTAIN_BUFF"));
    }

    /// <summary>Shows <paramref name="text"/> in the label <paramref name="key"/>, and hides the labels for other rewards.</summary>
    void ShowLine(string key, string? text)
    {
        // Skips the first label, because it shows the player's name.
        foreach (var line in Lines.AsSpan(1))
            SetVisible(line, line == key);
        SetVisible(SentenceEnd, key != BuffLine);
        SetLabel(key, text);
    }

    void ShowEffectByType(long gold, int itemId, long dia, eFountainType type)
    {
        if (DataManager.Instance.GetLoader<LoaderFountain>(eLoaderType.LoaderFountain)?.configConstant is not { } effects)
            return;
        Play(gold != 0, effects.fountainGoldRewardEffectId);
        Play(dia != 0, effects.fountainDiaRewardEffectId);
        Play(itemId != 0, effects.fountainItemRewardEffectId);
        var leastGrade = effects.fountainDiaRewardItemGradeForItemGainEffect;
        var isHighGrade = leastGrade != 0 && itemId != 0 && DataManager.Instance.GetItemData(itemId)?.itemRank >= leastGrade;
        Play(isHighGrade && type == eFountainType.Cash, effects.fountainDiaItemRewardEffectIDByItemGrade);

        void Play(bool isDue, int effectId)
        {
            if (isDue && effectId != 0)
                GetUIEventObject("obj_effect2")!.PlayEffect(effectId);
        }
    }
}
