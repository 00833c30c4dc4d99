using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the lines of a dialogue one after the other, each for the given time.</summary>
public class ChatCharaterFromTalkData : ChatCharater
{
    public Parameter<int> talkId = 0;

    NPCTalkTriggerData[] talkDatas = [];
    int chatIndex;

    protected override int LineCount => talkDatas.Length;

    protected override void OnExecute()
    {
        chatIndex = 0;
        talkDatas = DataManager.Instance.loaderEventTrigger.GetNPCTalkTriggerDatas(talkId.Value);
        TakeLine();
        base.OnExecute();
    }

    protected override void OnUpdate()
    {
        if (delayTime.Value > 0 && ElapsedTime >= delayTime.Value * chatIndex)
        {
            TakeLine();
            ChatMessage(show: true);
        }
        base.OnUpdate();
    }

    /// <summary>Sets the message to the dialogue's next line; empty after the last.</summary>
    void TakeLine()
    {
        message = "";
        if (chatIndex >= talkDatas.Length)
            return;
        var row = talkDatas[chatIndex];
        chatIndex++;
        if (!string.IsNullOrEmpty(row.message))
            message = row.message;
        else if (!string.IsNullOrEmpty(row.messageKey))
            message = Localization.Get(row.messageKey)!;
    }
}
