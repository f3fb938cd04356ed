using Corvane.Data.Features;
using Corvane.Meta.Tutorial.Lesson;

namespace Corvane.Meta.Tutorial;

/// <summary>Registers the services of the tutorial.</summary>
public sealed class TutorialFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(TutorialController), typeof(LessonPlayersBuilder)];
}
