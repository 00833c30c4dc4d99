using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows an NPC's dialogue page by page, and asks the player its questions.</summary>
[OptionalKeys("btn_close2", "btn_nextpage", "lbl_messagenpc", "lbl_addtitle", "lbl_page", "lbl_nextpage", "btn_skip")]
public abstract partial class PopUpMessageNPCBase : UIPopup3, ILateFrame
{
    const string BtnCloseUiKey = "btn_close2", BtnNextPageEventKey = "btn_nextpage";
    const string _npcMessageEventKey = "lbl_messagenpc", LabelTitleUiKey = "lbl_addtitle", LabelPageUiKey = "lbl_page", LabelTimeUiKey = "lbl_nextpage";
    protected const string BtnSkipUiObjKey = "btn_skip", RectConvenienceEventKey = "rect_convenience";
    const float AfterAcceptSeconds = 0.2f;

    NPCTalkTriggerData[] _messageDataList = [];
    List<Typewriter> _typewriters = [];
    Coroutine? coNextTalkTimer;
    int _currentIndex, _srcMessageId, charid;
    /// <summary>Number of the current dialogue. Delayed steps of earlier dialogues are ignored.</summary>
    int _talkNumber;
    uint _soundEffectKey;

    protected int zid { get; private set; }

    /// <summary>Whether the dialogue's text is still appearing letter by letter.</summary>
    public bool IsSpeaking => _typewriters.Exists(static writer => writer.IsWriting);

    public bool IsShowFromNpc(int npcZid) => IsShow && zid == npcZid;
    /// <summary>Whether the dialogue has another row after the current one.</summary>
    public bool IsRemainAdditionMsgForShow() => _messageDataList.Length - _currentIndex > 1;
    public NPCTalkTriggerData? GetCurrentNpcTalkTriggerData() => _messageDataList.ElementAtOrDefault(_currentIndex);
    [PublicAPI] public void EndMessage() => Hide();

    public virtual void SetMessageID(int id, int npcZid, int npcCharId, int originTalkId)
    {
        _talkNumber++; // cancels a delayed step of the previous dialogue
        zid = npcZid;
        charid = npcCharId;
        _currentIndex = 0;
        _srcMessageId = originTalkId != 0 ? originTalkId : id;
        _spinePrefabName = "";
        _messageDataList = DataManager.Instance.loaderEventTrigger.GetNPCTalkTriggerDatas(id);
        foreach (var row in _messageDataList)
            row.messagePageCounter = 0;
        TryStopSoundEffect();
        ShowMessage();
    }

    public override void Show()
    {
        base.Show();
        UIManager.Instance.isTalkingNPC = true;
        UIManager.Instance.TalkTakesKeys = TurnsPages;
        StopListening();
        if (zid != 0)
            EventManager.Trigger.GetUnitTrigger().onDeleteUnit += OnDeleteUnit;
    }

    public override void Hide()
    {
        EndShow();
        base.Hide();
    }

    public override void Delete()
    {
        if (IsShow)
            EndShow();
        _messageDataList = [];
        _currentIndex = 0;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Ignores a double click, because its two Click events have already turned the pages.
        if (type == UIEventType.DoubleClick)
            return;
        if (key == BtnNextPageEventKey)
            Advance();
        // Skips the remaining pages of the dialogue's current row.
        else if (key is BtnSkipUiObjKey or BtnCloseUiKey)
            AskingMessage();
        // Turns the page after a click on the background, which fills the screen.
        else if (key == RectConvenienceEventKey)
            OnTouchConvenienceRect();
    }

    // Turns the page by key. Runs late, because the key press would otherwise also start an attack.
    void ILateFrame.LateFrame()
    {
        if (IsShow && UIManager.Instance.TalkTakesKeys && !GameManager.IsTyping && Input.WentDown(Key.E))
            OnTouchConvenienceRect();
    }

    protected override void OnInit() => _typewriters = [.. Object.AllInChildren<Typewriter>(inactiveToo: true)];

    /// <summary>Whether a key turns the pages. If so, action keys are disabled.</summary>
    protected virtual bool TurnsPages => true;

    protected virtual void OnShowMessage(NPCTalkTriggerData data) { }
    protected virtual void OnTimer(float elapsed) { }

    /// <summary>Stops the timer, the sound and the listeners of a shown dialogue.</summary>
    protected virtual void EndShow()
    {
        StopCoroutine(coNextTalkTimer);
        TryStopSoundEffect();
        StopListening();
        if (UIManager.IsInstall)
        {
            UIManager.Instance.isTalkingNPC = false;
            UIManager.Instance.TalkTakesKeys = false;
        }
    }

    protected void TrySetLabel(string key, string? text)
    {
        if (HasUiEventObject(key))
            SetLabel(key, text);
    }

    protected void TrySetVisible(string key, bool isShow)
    {
        if (HasUiEventObject(key))
            SetVisible(key, isShow);
    }

    protected void SetPageLabel(NPCTalkTriggerData data, string labelUiKey) =>
        TrySetLabel(labelUiKey, data.GetTotalPageCount() < 2 ? "" : $"({data.messagePageCounter + 1}/{data.GetTotalPageCount()})");

    /// <summary>Runs when the player clicks the background or presses the page key.</summary>
    protected void OnTouchConvenienceRect() => Advance();

    /// <summary>Shows a page that is not the last one of the dialogue.</summary>
    protected virtual void SetNextUI(float showTime) => ShowPage(showTime, hasNextPage: true);

    /// <summary>Shows the last page of the dialogue.</summary>
    protected virtual void SetCloseUI(float showTime) => ShowPage(showTime, hasNextPage: false);

    void ShowMessage()
    {
        if (GetCurrentNpcTalkTriggerData() is not { } row)
        {
            Hide();
            return;
        }
        StopCoroutine(coNextTalkTimer);
        TryPlaySoundEffect(row);
        OnShowMessage(row);
        TrySetLabel(LabelTitleUiKey, row.title);
        TrySetLabel(_npcMessageEventKey, row.GetPage());
        if (HasNPCPortrait)
        {
            var isReplaced = _spinePrefabName.Length > 0;
            SetNPCFace(isReplaced ? _spinePrefabName : row.texture, isSpine: isReplaced || row.isSpine, row);
        }
        SetSmallPortrait(row.portraitSmallTexture);
        SetPageLabel(row, LabelPageUiKey);
        if (row.IsNextPage() || IsRemainAdditionMsgForShow())
            SetNextUI(row.timer);
        else
            SetCloseUI(row.timer);
    }

    /// <summary>Shows a page for <paramref name="showTime"/> seconds, or skips it if that is 0.</summary>
    void ShowPage(float showTime, bool hasNextPage)
    {
        TrySetVisible(BtnCloseUiKey, !hasNextPage);
        TrySetVisible(BtnNextPageEventKey, hasNextPage);
        TrySetVisible(BtnSkipUiObjKey, true);
        if (showTime <= 0)
        {
            Advance();
            return;
        }
        Show();
        _typewriters.FindAll(writer => writer.IsActiveAndEnabled).ForEach(writer => writer.Restart());
        if (Object.ActiveInHierarchy)
            coNextTalkTimer = StartCoroutine(NextTalkTimer(showTime, hasNextPage));
    }

    IEnumerator NextTalkTimer(float timer, bool hasNextPage)
    {
        var shown = -1;
        for (float elapsed = 0; elapsed < timer; elapsed += Clock.Delta)
        {
            OnTimer(elapsed);
            // Counts down to 0, so a page of 5 seconds starts with 4.
            var left = Math.Min((int)(timer - elapsed), (int)MathF.Ceiling(timer) - 1);
            if (left != shown)
            {
                shown = left;
                TrySetLabel(LabelTimeUiKey, Localization.Format(hasNextPage ? "UINextCountDown" : "UIClosed", left));
            }
            yield return null;
        }
        Advance();
    }

    /// <summary>Shows the dialogue's next page, question or table row.</summary>
    void Advance()
    {
        var hasNextPage = GetCurrentNpcTalkTriggerData()?.SetNextPage() == true;
        if (hasNextPage)
            ShowMessage();
        else
            AskingMessage();
    }

    /// <summary>Asks the current row's question, or shows the next row. A Talk_Complete row also raises onNPCTalk.</summary>
    void AskingMessage()
    {
        var row = GetCurrentNpcTalkTriggerData();
        if (row?.resultType is not (eNPCTalkResultType.Talk_Asking or eNPCTalkResultType.Quest_Asking))
        {
            if (row?.resultType == eNPCTalkResultType.Talk_Complete)
                EventManager.NPCTalkEnd(_srcMessageId, result: true, zid, charid);
            NextMessage();
            return;
        }
        Hide();
        // Requires two ids in askingMessage: of the question or quest, and of the dialogue after a refusal.
        if (row.askingMessage is not [var asked, _, ..])
            return;
        if (row.resultType == eNPCTalkResultType.Talk_Asking && DataManager.Instance.loaderEventTrigger.GetNPCTalkTriggerData(asked) is { } question)
            PopupTalkAsking.CreateAskingUI(question, OnAskingResult);
        else if (row.resultType == eNPCTalkResultType.Quest_Asking && QuestManager.Instance.GetQuest(asked) is { } offer)
            PopupQuestAsking.CreateAskingUI(offer.questData, OnAskingResult);
        else
            return;
        UIManager.Instance.isTalkingNPC = true;
    }

    void OnAskingResult(PopUpMessageBox.ePopupResult result, object? argument)
    {
        // Ignores the answer if the popup was destroyed while the question was open.
        if (this == null)
            return;
        // Gets the second id, which belongs to the dialogue after a refusal.
        if (GetCurrentNpcTalkTriggerData()?.askingMessage is not [_, var afterRefusal, ..])
            return;
        // Does not continue the dialogue if argument is null, because the question has closed without an answer.
        if (argument is null)
        {
            // Ends the dialogue only if the popup is hidden. A visible popup already plays another dialogue.
            if (!IsShow)
                EndShow();
            return;
        }
        var isAccepted = result == PopUpMessageBox.ePopupResult.Ok;
        var talk = _talkNumber;
        EventManager.NPCTalkEnd(_srcMessageId, isAccepted, zid, charid);
        if (!isAccepted)
        {
            SetMessageID(afterRefusal, zid, charid, originTalkId: 0);
            return;
        }
        // Delays the next message with the UI manager, because a hidden popup cannot run coroutines.
        UIManager.Instance.delayActionProcess.AddSecondDelayAction(AfterAcceptSeconds, () =>
        {
            if (this != null && talk == _talkNumber)
                NextMessage();
        });
    }

    void NextMessage() => ShowNextMessage(_currentIndex + 1);

    /// <summary>Closes this popup, and shows the dialogue's table row at <paramref name="index"/>, if there is one.</summary>
    void ShowNextMessage(int index)
    {
        Hide();
        if (index < _messageDataList.Length)
            PopUpMessageNPC.Show(_messageDataList[index].Id, zid, charid, _srcMessageId);
    }

    void OnDeleteUnit(int deletedZid, int charId)
    {
        if (deletedZid == zid)
            Hide();
    }

    void StopListening()
    {
        if (EventManager.IsInstall)
            EventManager.Trigger.GetUnitTrigger().onDeleteUnit -= OnDeleteUnit;
    }

    /// <summary>Starts a dialogue text's sound once, not again on each page.</summary>
    void TryPlaySoundEffect(NPCTalkTriggerData data)
    {
        if (_soundEffectKey == 0 && data.effectID != 0)
            _soundEffectKey = EffectManager.PlayEffect(data.effectID, Object);
    }

    void TryStopSoundEffect()
    {
        if (!EffectManager.IsNullEffectKey(_soundEffectKey))
            EffectManager.DeleteEffect2(_soundEffectKey);
        _soundEffectKey = 0;
    }
}
