using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a message above a character's head, and runs for a given time.</summary>
public class ChatCharater : CharacterTask
{
    public string message = "";

    /// <summary>Whether the message is a localization key.</summary>
    public bool localize;
    public bool closeChatFinish;
    public Parameter<float> delayTime = 1;

    float showTime;

    protected virtual int LineCount => 1;

    protected override void OnExecute()
    {
        base.OnExecute();
        showTime = delayTime.Value * LineCount;
        ChatMessage(show: true);
    }

    protected override void OnUpdate()
    {
        if (ElapsedTime < showTime)
            return;
        if (closeChatFinish)
            ChatMessage(show: false);
        EndAction();
    }

    /// <summary>Shows the message. Does nothing if <paramref name="show"/> is false, because ChatMsg ignores an empty text.</summary>
    protected void ChatMessage(bool show)
    {
        var character = Character;
        if (character == null)
            return;
        var text = localize && message.Length > 0 ? Localization.Get(message) : message;
        character.ChatMsg(show ? text : "", eChatType.Normal);
    }
}
