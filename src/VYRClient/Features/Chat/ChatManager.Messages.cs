/*
 * Builds the client's own chat lines for quests, items, enchants, fountain coins and pets, and
 * decides where they may appear. If a message concerns a quest, item or pet, its table row is
 * looked up first, and nothing is shown without one. Quest texts go through SystemNotifyOnBoth
 * with a content kind, so CanChat filters them line by line; the other texts go through AddLine,
 * which passes no kind. ShowBannerAndLine also puts the text in the banner queue, and the code for
 * server notices shares it and the colour helpers.
 */
using Engine;
using VYRShareLib;
using View = VYRShareLib.LoaderChatOptionTable.eUIChatViewType;

namespace VYRClient;

// Chat lines and banners that the client itself creates.
public partial class ChatManager
{
    /// <summary>
    /// The matrix has a row per content kind and a column per view, and only the value 1 permits
    /// output. Without a matrix, or for a kind past its last row, the answer is true.
    /// </summary>
    public static bool CanChat(eUIContentNotify kind, View view)
    {
        var matrix = DataManager.Instance.loaderChatOption.optionMatrix;
        if (matrix is null || (int)kind >= matrix.GetLength(0))
            return true;
        return matrix[(int)kind, (int)view] == 1;
    }

    public static string GetStringWhere(eUIContentNotify kind) => kind switch
    {
        eUIContentNotify.Craft => Localization.Format("UICraft"),
        eUIContentNotify.CraftGreat => Localization.Format("UIgreatCraft"),
        eUIContentNotify.PetUpgrade => Localization.Format("UI_Pet_PetAwakeMaintile"),
        eUIContentNotify.PetMix => Localization.Format("UI_Pet_PetMix_MainTile"),
        _ => "",
    };

    /// <summary>Shows a short message, and adds it to the chat.</summary>
    public void Announce(string? text)
    {
        Toast.Show(text);
        SystemNotifyOnBoth(text, eChatType.System);
    }

    public void SystemNotifyOnBoth(eUIContentNotify kind, string text) => ForEachLine(text, line => SystemNotifyOnBothWithoutSplit(kind, line));

    /// <summary>
    /// The first permitted view wins, in the order Both, Box, Hud. With Both off and Box on, the
    /// text goes to the box alone; with all three off it is dropped.
    /// </summary>
    public void SystemNotifyOnBothWithoutSplit(eUIContentNotify kind, string text)
    {
        if (CanChat(kind, View.Both))
            SystemNotifyOnBothWithoutSplit(text, eChatType.System);
        else if (CanChat(kind, View.Box))
            SystemNotifyOnBoxWithoutSplit(text);
        else if (CanChat(kind, View.Hud))
            SystemNotifyOnHudWithoutSplit(text);
    }

    public void OnQuestMsg(Quest? quest, eUIChatReport report)
    {
        if (quest is null || DataManager.Instance.GetQuestData(quest.questId) is not { } row)
            return;
        // Matters only for progress reports. A hunt at 3 of 10 uses UIQuestUnitEvent with 3 and 10
        // as arguments, while a quest type outside this list uses UI_MsgProgress.
        var hasCount = row.questType is eQuestType.Hunt or eQuestType.HuntSpecificRace or eQuestType.HuntByMobGrade
            or eQuestType.GetQuestItem or eQuestType.GetGold or eQuestType.Collection;
        var (kind, key) = report switch
        {
            eUIChatReport.OnSubscribe => (eUIContentNotify.QuestGain, "UI_MsgAccepted"),
            eUIChatReport.OnValueChange => (eUIContentNotify.QuestProgress, hasCount ? "UIQuestUnitEvent" : "UI_MsgProgress"),
            eUIChatReport.OnCompleteQuest => (eUIContentNotify.QuestSuccess, "UIQuestUnitComplete"),
            eUIChatReport.OnFailQuest => (eUIContentNotify.QuestFail, "UI_MsgFail"),
            _ => (eUIContentNotify.MAX, null),
        };
        // A null key marks a report that has no message, so nothing is sent for it.
        if (key is not null)
            SystemNotifyOnBoth(kind, Localization.Format(key, Localization.Get(row.completeDesc), quest.progressCount, row.completeValue));
    }

    public void OnItemObtain(List<ItemIdCountPair> items) => items.ForEach(GeneralItemObtain);

    public void GeneralItemObtain(ItemIdCountPair item)
    {
        if (item.count == 0 || DataManager.Instance.GetItemData(item.itemId) is not { } row)
            return;
        var hasCount = row.stackType is eItemStackType.Stackable or eItemStackType.NotCombine;
        AddLine(Localization.Format(hasCount ? "UIMsgGetStackItem" : "UIMsgGetItem", GradeName(row, escaped: true), item.count));
    }

    public void OnItemEnchantMsg(int itemId, int enchantNum)
    {
        if (DataManager.Instance.GetItemData(itemId) is { } row)
            AddLine(Localization.Format("UIMsgEnchant", GradeName(row, escaped: true), EnchantLevel(enchantNum)));
    }

    public void OnItemUseMsg(string text)
    {
        // Asks for the Both view alone, so this text has no fallback to the box or the HUD.
        if (CanChat(eUIContentNotify.ItemUse, View.Both))
            AddLine(text);
    }

    public void OnFountain_CoinThrow(eFountainType type)
    {
        if (type == eFountainType.Gold)
            AddLine($"[ecb8fd]{Localization.Get("FOUNTAIN_throw_coin")}[-]");
    }

    public void PetMixMsg(eUIContentNotify kind, int petId, string? name)
    {
        if (DataManager.Instance.GetPetData(petId) is not { } pet)
            return;
        // A PetAdd message is a chat line for a pet of any rank. Other kinds need a pet that
        // IsSpecial accepts, and also get a banner.
        if (kind == eUIContentNotify.PetAdd)
            AddLine(Localization.Format("UI_MsgGet", GradeName(pet)));
        else if (IsSpecial(pet))
            ShowBannerAndLine(Localization.Format("UIMsgGetSpacialItem_PetMix", GetStringWhere(kind), InChannelColor(name), GradeName(pet)));
    }

    static bool IsSpecial(PetData pet) => (int)pet.petRank >= DataManager.Instance.GetConfigConstatant().getSpecialPetRank;

    static string EnchantLevel(int level) => $"[e67c00]{level}[-]";

    /// <summary>
    /// The [-] ends the colour that the prefix opens, so text after the name keeps its own colour.
    /// Pass a plain name, because the colour is added here.
    /// </summary>
    static string InChannelColor(string? name, eChatType color = eChatType.System) => $"{TextParser.GetColoredTypeString(color, border: true)}{name}[-]";

    static string GradeName(ItemData row, bool escaped) => ItemUtil.InGradeColor(row, TextParser.ItemName(row, escaped, addEnchantInfo: false));

    static string GradeName(PetData pet) => $"{ItemUtil.GetItemGradeColorToHex(pet.petRank, includeBorder: true)}{Localization.Get(pet.name)}[-]";

    void AddLine(string text) => SystemNotifyOnBoth(text, eChatType.System);

    void ShowBannerAndLine(string text) => ShowBannerAndLine(_ => text);

    /// <summary>Shows a banner, and adds a line to the chat.</summary>
    /// <param name="text">returns the text; receives true for the chat line, which needs escaped brackets, and false for the banner</param>
    void ShowBannerAndLine(Func<bool, string> text)
    {
        // The function runs once for each output, so it should only build a string.
        AddPopupHudMessageGetItem(text(false), defaultTime, delayTime: 0);
        AddLine(text(true));
    }
}
