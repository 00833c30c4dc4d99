using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An emoji that the player can show above the character.</summary>
public class CardHudChatEmoji : UICard
{
    public MacroData? Data { get; set; }

    /// <summary>Column and row of the emoji on its page, from 1 at the lower left.</summary>
    public Vector2 posVec { get; private set; }

    public void SetPosVector(int column, int row) => posVec = new(column, row);

    public void ShowIn(Grid grid, MacroData row)
    {
        Data = row;
        EventSelect = OnSelectCardBtnChatIcon;
        CardGrid.ShowExisting(this, grid.Object);
    }

    public void PushCard()
    {
        Data = null;
        OnPushMemoryPool();
    }

    public override void Refresh()
    {
        if (Data is not null)
            SetTexture("tex_emoji", string.Format(UIName.PATH_EMOJI, Data.nameKey));
    }

    /// <summary>Sends the emoji's key as a chat line. The key is the same in all languages.</summary>
    static void OnSelectCardBtnChatIcon(UICard card)
    {
        if (card is CardHudChatEmoji { Data.nameKey: { } key })
            ChatManager.Instance.SendURLChat(key, TextParser.eParserType.Emoji);
        WidgetHudChatExpand.TypeOn();
    }
}
