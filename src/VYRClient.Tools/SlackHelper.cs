using System.Collections;
using System.Text;
using System.Text.Json.Nodes;
using Engine;

namespace VYRClient;

/// <summary>Posts messages to a chat channel through a webhook. Closing the scene drops queued messages.</summary>
public class SlackHelper : Component
{
    /// <summary>The setting for the webhook's address. Never log the address: it holds a secret.</summary>
    public const string WebHookSetting = "SlackWebHookUrl";
    const string UserName = "client.log", LogChannel = "log";
    const int MostEmptyChecks = 60, ChunkLength = 10000, RuleLength = 137;
    const float SecondsBetweenPosts = 0.5f;

    public readonly record struct MessageInfo(string channel, string msg);

    readonly Queue<MessageInfo> allMessages = [];

    static string WebHookUrl => StoredSettings.GetString(WebHookSetting);

    public static void PostMessage(string channel, string message)
    {
        if (!CheckAddress())
            return;
        if (Scenes.Find<SlackHelper>() is not { } poster)
        {
            poster = new SceneObject(nameof(SlackHelper)).AddComponent<SlackHelper>();
            // PostAllMessage runs this callback after a minute without messages.
            poster.StartCoroutine(poster.PostAllMessage(() =>
            {
                // Hides the object from Scenes.Find until it is destroyed.
                poster.Object.SetActive(false);
                Destroy(poster.Object);
            }));
        }
        poster.AddMessage(channel, message);
    }

    public static void SendAllLogToSlack()
    {
        if (!CheckAddress())
            return;
        var lines = new List<string>();
        var chunk = new StringBuilder();
        GameLog.GetAllLogMessage(ref lines);
        PostMessage(LogChannel, "#### Game Log ".PadRight(RuleLength, '='));
        foreach (var line in lines)
        {
            chunk.Append(line).Append('\n');
            if (chunk.Length <= ChunkLength)
                continue;
            PostMessage(LogChannel, chunk.ToString());
            chunk.Clear();
        }
        // Posts the remaining log lines. The message is empty if there are none.
        PostMessage(LogChannel, chunk.ToString());
        PostMessage(LogChannel, new string('=', RuleLength));
    }

    public void AddMessage(string channel, string message) => allMessages.Enqueue(new MessageInfo(channel, message));

    IEnumerator PostAllMessage(Action onEnd)
    {
        var emptyChecks = 0;
        while (emptyChecks < MostEmptyChecks || allMessages.Count > 0)
        {
            if (allMessages.Count > 0)
            {
                emptyChecks = 0;
                yield return PostTopMessage();
                yield return Waiters.Seconds(SecondsBetweenPosts);
            }
            else
            {
                emptyChecks++;
                yield return Waiters.Seconds(1);
            }
        }
        onEnd();
    }

    IEnumerator PostTopMessage()
    {
        var (channel, text) = allMessages.Dequeue();
        var payload = new JsonObject { ["username"] = UserName, ["icon_emoji"] = "ghost", ["channel"] = channel, ["text"] = text };
        using var request = WebRequest.Post(WebHookUrl, KeyValuePair.Create("payload", payload.ToJsonString()));
        yield return request;
    }

    /// <summary>Returns whether the webhook's address is set. Logs a warning if it is not.</summary>
    static bool CheckAddress()
    {
        if (WebHookUrl.Length == 0)
            Log.Warning($"Nothing is posted: the stored setting {WebHookSetting} is empty");
        return WebHookUrl.Length > 0;
    }
}
