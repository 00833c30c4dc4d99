namespace VYRShareLib;

/// <summary>One speech of a talk with an NPC, in pages.</summary>
[TableRecord]
public partial class NPCTalkTriggerData : EventTriggerData
{
    public override EventTriggerType CastType => EventTriggerType.NPCTalkTriggerData;
    public override eTriggerType GetEventType() => eTriggerType.NPCTalk;

    [Index(11)] public virtual int uiType { get; set; } // popup that shows the speech
    [Index(12)] public virtual string? texture { get; set; } // the portrait
    [Index(13)] public virtual bool isSpine { get; set; } // the portrait is animated
    [Index(14)] public virtual string? portraitSmallTexture { get; set; }
    [Index(15)] public virtual bool isRightPortrait { get; set; }
    [Index(16)] public virtual string? bgTexturePath { get; set; }
    [Index(17)] public virtual string? bgSpinePath { get; set; }
    [Index(18)] public virtual bool isBgSpine { get; set; }
    [Index(19)] public virtual bool isBgOnly { get; set; }
    [Index(20)] public virtual int modelId { get; set; }
    [Index(21)] public virtual string? title { get; set; } // in the player's language
    [Index(22), TextKey] public virtual string? titleKey { get; set; }
    [Index(23)] public virtual string? message { get; set; } // in the player's language
    [Index(24), TextKey] public virtual string? messageKey { get; set; }
    [Index(25), RefersTo("EffectData.id")] public virtual int effectID { get; set; }
    [Index(26)] public virtual int addMessage { get; set; } // the next speech; 0 ends the talk
    [Index(27)] public virtual eNPCTalkResultType resultType { get; set; }
    [Index(28)] public virtual int[]? askingMessage { get; set; } // id of the speech or quest that the player can accept, then id of the talk that follows if he declines
    [Index(29)] public virtual float timer { get; set; } // seconds until the talk continues automatically
    [Index(30)] public virtual string[]? pageMessage { get; set; }
    [Index(31)] public virtual int messagePageCounter { get; set; }

    /// <summary>Sets the texts in the player's language. [p] begins a new page.</summary>
    public override bool EngineConvert(DataManager dataManager)
    {
        if (DataManager.Instance.Localazation is not { } texts)
            return false;
        var text = TextOf(texts, messageKey);
        title = TextOf(texts, titleKey);
        pageMessage = text.Split("[p]");
        message = text.Replace("[p]", "\n", StringComparison.Ordinal);
        messagePageCounter = 0;
        bgTexturePath ??= "";
        bgSpinePath ??= "";
        return true;
    }

    static string TextOf(DataManager.GetLocalazation texts, string? key) =>
        string.IsNullOrEmpty(key) ? "" : (texts(key, warnIfMissing: true) ?? "").Replace("\\n", "\n", StringComparison.Ordinal);

    public int GetTotalPageCount() => pageMessage?.Length ?? 0;

    /// <summary>Returns the current page, or null after the last one.</summary>
    public string? GetPage() => messagePageCounter < GetTotalPageCount() ? pageMessage![messagePageCounter] : null;

    public bool IsNextPage() => messagePageCounter + 1 < GetTotalPageCount();

    public bool SetNextPage()
    {
        if (!IsNextPage())
            return false;
        messagePageCounter++;
        return true;
    }
}
