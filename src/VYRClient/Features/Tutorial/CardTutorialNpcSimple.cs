namespace VYRClient;

/// <summary>The guide's text without her portrait.</summary>
public class CardTutorialNpcSimple : CardTutorialNpc;
