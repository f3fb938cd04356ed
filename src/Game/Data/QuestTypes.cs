/*
 * Sorts quests into groups with explicit numbers, so reordering the entries changes no value.
 */
namespace Corvane.Data;

/// <summary>The groups of quests.</summary>
public enum EQuestSectionType
{
    Day = 0,
    Week = 1,
    MainCareer = 2,
    SubCareer = 3,
    EventQuest_01 = 4,
    ChallengeQuest = 5,
    TestQuest = 6,
}
