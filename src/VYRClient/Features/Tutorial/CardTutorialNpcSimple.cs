namespace VYRClient;

/// <summary>The text of the tutorial's guide, without her portrait.</summary>
public class CardTutorialNpcSimple : CardTutorialNpc;
