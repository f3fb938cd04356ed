using Corvane.Data.Features;
using Corvane.Meta.Collection.Emojis;
using Corvane.Meta.Collection.Suggestions;
using Corvane.Meta.Collection.Talents;

namespace Corvane.Meta.Collection;

/// <summary>Registers the services of the collection: cards, talents, emoji and suggested decks.</summary>
public sealed class CollectionFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(CardScreens), typeof(CollectionNews), typeof(TalentSections),
        typeof(EmojiController), typeof(EmojiDeck), typeof(DeckGenerationHelper), typeof(DeckPictures),
    ];
}
