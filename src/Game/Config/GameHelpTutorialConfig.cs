namespace Corvane.Config;

/// <summary>What the help in battle points at.</summary>
/// <param name="TowersByDamagePriority">The strongest first.</param>
/// <param name="ForceMergeTowers">Towers whose use lies in merging them.</param>
public sealed record GameHelpTutorialConfig(IReadOnlyList<int> TowersByDamagePriority, IReadOnlyList<int> ForceMergeTowers);
