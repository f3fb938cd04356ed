namespace Corvane.Config;

/// <summary>The order of towers by which the game advises beginners, in battle and after a defeat.</summary>
/// <param name="TowersByDamagePriority">The ids of the towers, the strongest first.</param>
/// <param name="ForceMergeTowers">The ids of the towers that are only useful when merged: beginners are told to merge them first.</param>
public sealed record GameHelpTutorialConfig(IReadOnlyList<int> TowersByDamagePriority, IReadOnlyList<int> ForceMergeTowers);
