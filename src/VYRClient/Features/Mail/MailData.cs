/*
 * Holds one mail's content, which RefreshMailData replaces as a whole; before the first call,
 * texts and list are empty and amounts are 0.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A component that holds the text, money and items of a mail.</summary>
public class MailData : Component
{
    public string TITLE { get; private set; } = "";
    public string CONTENTS { get; private set; } = "";
    public long Gold { get; private set; }
    public long cash { get; private set; }
    public List<Item> enclosedItem { get; private set; } = [];

    [PublicAPI]
    public void RefreshMailData(string mailTitle, string mailContents, long enclosedGold, long enclosedCash, List<Item> items)
    {
        TITLE = mailTitle;
        CONTENTS = mailContents;
        Gold = enclosedGold;
        cash = enclosedCash;
        // Keeps the caller's list, not a copy, so later changes to it show here.
        enclosedItem = items;
    }
}
