using Corvane.Data.Features;
using Corvane.Meta.Tutorial.Lesson;

namespace Corvane.Meta.Tutorial;

/// <summary>The first ten minutes.</summary>
public sealed class TutorialFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(TutorialController), typeof(LessonPlayersBuilder)];
}
