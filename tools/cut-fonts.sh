#!/usr/bin/env bash
# Cuts the fonts of the languages down to the letters of their texts and those that people have in their names.
# Run it again when the linter misses letters in a translation. It needs npm and Debian's package fonttools.
set -euo pipefail
cd "$(dirname "$0")/.."
fonts=content/fonts/languages
mkdir -p "$fonts"
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT

# The common part of an old character set of two bytes a letter: its name, and the range of the first bytes.
common() {
    python3 -c "print(''.join(bytes([a, b]).decode('$1', 'ignore') for a in range($2, $3 + 1) for b in range(0x40, 0xFF)))"
}

block() {
    python3 -c "print(''.join(map(chr, range($1, $2 + 1))))"
}

# A language's code, the package of its font, the file in it, and the letters of names.
cut_font() {
    # Latin letters and digits are left to the game's own fonts, so that numbers look alike everywhere.
    { cat "content/texts/$1"/*.json; grep "\"$1\"" src/Game/Ui/Texts/Language.cs; echo "$4"; } | LC_ALL=C tr -d 'A-Za-z0-9' > "$work/$1.txt"
    mkdir "$work/$1"
    (cd "$work/$1" && npm pack --silent "@expo-google-fonts/$2" > /dev/null && tar xzf ./*.tgz)
    pyftsubset "$work/$1/package/$3" --text-file="$work/$1.txt" --layout-features='*' --no-hinting --output-file="$fonts/$1.ttf"
    cp "$work/$1/package/LICENSE_FONT" "$fonts/$1-OFL.txt"
}

cut_font ja m-plus-rounded-1c@0.4.4 900Black/MPLUSRounded1c_900Black.ttf "$(common euc_jp 0xA1 0xCF)"
cut_font zh-Hans noto-sans-sc@0.4.3 900Black/NotoSansSC_900Black.ttf "$(common gb2312 0xB0 0xD7)"
cut_font zh-Hant noto-sans-tc@0.4.3 900Black/NotoSansTC_900Black.ttf "$(common big5 0xA4 0xC6)"
cut_font ko noto-sans-kr@0.4.3 900Black/NotoSansKR_900Black.ttf "$(common euc_kr 0xB0 0xC8)"
cut_font th noto-sans-thai@0.4.2 900Black/NotoSansThai_900Black.ttf "$(block 0x0E00 0x0E7F)"
cut_font hi baloo-2@0.4.2 800ExtraBold/Baloo2_800ExtraBold.ttf "$(block 0x0900 0x097F)"
