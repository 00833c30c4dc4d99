namespace VYRClient;

/// <summary>A line of the hot times, shown as it is.</summary>
public struct UIEventData
{
    public string eventName, startTimeStr, endTimeStr, eventValue;

    public void Copy(UIEventData other) => this = other;

    public void Copy(string[] fields) => (eventName, startTimeStr, endTimeStr, eventValue) = (fields[0], fields[1], fields[2], fields[3]);
}
