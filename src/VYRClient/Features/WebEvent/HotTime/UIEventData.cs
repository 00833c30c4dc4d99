namespace VYRClient;

/// <summary>Texts of a row in the hot time popup.</summary>
public struct UIEventData
{
    public string eventName, startTimeStr, endTimeStr, eventValue;

    [PublicAPI] public void Copy(UIEventData other) => this = other;

    [PublicAPI]
    public void Copy(string[] fields)
    {
        eventName = fields[0];
        startTimeStr = fields[1];
        endTimeStr = fields[2];
        eventValue = fields[3];
    }
}
