using VYRShareLib;

namespace VYRClient;

/// <summary>What is said and heard.</summary>
public partial class ChatManager : iContents
{
    public static ChatManager Instance => ContentsManager.Get<ChatManager>(eContentsType.Chat)!;

    public override void OnInstall() { }
    public override void OnUninstall() { }

    public void OnItemObtain(List<ItemIdCountPair> items) { } // TODO(Chat)
    public void SendURLChat(int id, TextParser.eParserType type) { } // TODO(Chat)
    public void OnItemUseMsg(string text) { } // TODO(Chat)
    public bool SystemNotifyOnBoth(string text, eChatType type) => false; // TODO(Chat)
    public bool SystemNotifyOnBoth_ColorHead(string? text, string hexColor) => false; // TODO(Chat)
    public void AddPopupHudMessageBoxWith(string title, string text, float showTime) => PopupHudMessageBoxWith.Show(title, text, showTime, false); // TODO(Chat): queue it
    public void SystemNotifyOnDebug(string text) { } // TODO(Chat)

    public bool SystemNotifyOnHud(string? text) => false; // TODO(Chat)
    public void AddPopupHudZoneNotify(int zoneId, int areaId) { } // TODO(Chat)
    public void OnItemEnchantMsg(int itemId, int enchantNum) { } // TODO(Chat)
    public void PopAchievement(eQuestType type) { } // TODO(Chat)
}
